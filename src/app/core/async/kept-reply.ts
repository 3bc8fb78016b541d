/** One request for all callers, its reply kept. A failed request is forgotten: the next caller asks again. */
export class KeptReply<T> {
  private reply: Promise<T> | undefined;
  private readonly ask: () => Promise<T>;

  constructor(ask: () => Promise<T>) {
    this.ask = ask;
  }

  get(): Promise<T> {
    if (!this.reply) {
      const reply = this.ask();
      this.reply = reply;
      reply.catch(() => {
        if (this.reply === reply) this.forget();
      });
    }
    return this.reply;
  }

  forget(): void {
    this.reply = undefined;
  }
}
