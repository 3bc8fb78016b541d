/**
 * Reduces rich text to a small set of tags, without attributes except a link's web, mail or phone
 * address.
 */
const KEPT_TAGS = new Set('a b blockquote br div em h1 h2 h3 h4 h5 h6 i li ol p s span strong sub sup u ul'.split(' '));

const SAFE_LINK = /\shref\s*=\s*["']?((?:https?:|mailto:|tel:)[^"'\s>]*)/i;

/** Keeps the plain tags of a rich text; scripts, styles and attributes go. */
export function cleanMarkup(text: string): string {
  // Scripts and styles go first, with their content: removing just the tags would leave their code
  // as text.
  return text
    .replace(/<(script|style|iframe|object)\b[\s\S]*?(<\/\1\s*>|$)/gi, '')
    .replace(/<!--[\s\S]*?(-->|$)/g, '')
    .replace(/<(\/?)([a-z][a-z0-9]*)\b([^>]*)(>|$)/gi, (_tag, slash: string, name: string, attributes: string) => {
      const tag = name.toLowerCase();
      // The enclosed text stays: `<font>Hi</font>` becomes `Hi`.
      if (!KEPT_TAGS.has(tag)) return '';
      const link = tag === 'a' && !slash ? SAFE_LINK.exec(attributes)?.[1] : undefined;
      return link ? `<a href="${link}">` : `<${slash}${tag}>`;
    });
}
