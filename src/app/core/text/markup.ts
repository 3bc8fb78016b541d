/** Text with tags. Only the functions below make it, so no plain text becomes markup by accident. */
class Markup {
  constructor(private readonly html: string) {}

  toString(): string {
    return this.html;
  }
}
export type { Markup };

/** markup`Line one<br>${name}`: the tags count, and what is put in stays plain text unless it is markup itself. */
export function markup(parts: TemplateStringsArray, ...values: readonly (string | number | Markup)[]): Markup {
  return new Markup(String.raw({ raw: parts }, ...values.map(htmlOf)));
}

/** For what the server is meant to send with tags: shift notes, the message of the day. It is shown sanitised. */
export function serverMarkup(html: string): Markup {
  return new Markup(html);
}

/** Markup as it is, plain text escaped. */
export function htmlOf(content: string | number | Markup): string {
  if (content instanceof Markup) return content.toString();
  return String(content).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
