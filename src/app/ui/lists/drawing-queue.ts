import { Service } from '@angular/core';

/**
 * Draws one entry a frame, of all lists together, and between two frames: made inside one, an entry adds to the time
 * that its styles, layout and paint take there, and the scrolling stutters.
 */
@Service()
export class DrawingQueue {
  private readonly waiting = new Set<() => void>();
  private isDue = false;

  /** Gives the way to take it back. */
  add(draw: () => void): () => void {
    this.waiting.add(draw);
    this.plan();
    return () => this.waiting.delete(draw);
  }

  private plan(): void {
    if (this.isDue || !this.waiting.size) return;
    this.isDue = true;
    requestAnimationFrame(() => setTimeout(() => this.drawNext()));
  }

  private drawNext(): void {
    const draw = this.waiting.values().next().value;
    if (draw) this.waiting.delete(draw);
    this.isDue = false;
    this.plan();
    draw?.();
  }
}
