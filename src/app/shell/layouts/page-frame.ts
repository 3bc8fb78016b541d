/**
 * A layout with pages of its own. Ionic tells only the outlet that changes, so the page on show would not hear that
 * its whole frame leaves or returns: the frame passes these events on to the page's element.
 */
export abstract class PageFrame {
  private shown?: HTMLElement;
  private left?: HTMLElement;

  /** To be called before a page enters the frame's outlet. */
  protected remember({ enteringView }: { enteringView: { element: HTMLElement } }): void {
    this.shown = enteringView.element;
  }

  ionViewWillEnter(): void {
    this.returned?.dispatchEvent(new CustomEvent('ionViewWillEnter'));
  }
  ionViewDidEnter(): void {
    this.returned?.dispatchEvent(new CustomEvent('ionViewDidEnter'));
  }
  ionViewWillLeave(): void {
    this.left = this.shown;
    this.left?.dispatchEvent(new CustomEvent('ionViewWillLeave'));
  }
  ionViewDidLeave(): void {
    this.left?.dispatchEvent(new CustomEvent('ionViewDidLeave'));
  }

  /** The page that was on show when the frame left; another one hears of its entry from the outlet. */
  private get returned(): HTMLElement | undefined {
    return this.shown === this.left ? this.left : undefined;
  }
}
