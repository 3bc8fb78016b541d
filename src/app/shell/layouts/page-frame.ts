type Hook = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave';
type Page = Partial<Record<Hook, () => void>>;

/**
 * A layout with pages of its own. Ionic tells only the outlet that changes, so the page on show would not hear that
 * its whole frame leaves or returns: the frame passes its own hooks on.
 */
export abstract class PageFrame {
  private shown?: Page;
  private left?: Page;

  /** To be called before a page enters the frame's outlet. */
  protected remember({ enteringView }: { enteringView: { ref: { instance: unknown } } }): void {
    this.shown = enteringView.ref.instance as Page;
  }

  ionViewWillEnter(): void {
    this.returned?.ionViewWillEnter?.();
  }
  ionViewDidEnter(): void {
    this.returned?.ionViewDidEnter?.();
  }
  ionViewWillLeave(): void {
    this.left = this.shown;
    this.left?.ionViewWillLeave?.();
  }
  ionViewDidLeave(): void {
    this.left?.ionViewDidLeave?.();
  }

  /** The page that was on show when the frame left; another one hears of its entry from the outlet. */
  private get returned(): Page | undefined {
    return this.shown === this.left ? this.left : undefined;
  }
}
