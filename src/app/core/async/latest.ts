/**
 * Keeps late answers out. What asks the server begins a visit of a page or a load of a list here; the function it gets
 * says whether that still goes on, or was left or begun anew meanwhile.
 */
export class Latest {
  private count = 0;

  /** Ends what went on before. */
  begin(): () => boolean {
    this.count++;
    return this.follow();
  }

  /** For what was begun elsewhere. */
  follow(): () => boolean {
    const own = this.count;
    return () => own === this.count;
  }

  end(): void {
    this.count++;
  }
}
