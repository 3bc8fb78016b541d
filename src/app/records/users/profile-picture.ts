import type { Picture } from './user-record';

/** The image host's addresses start with a part of fixed length, whose last character is a "/". */
const PREFIX_LENGTH = 46;
const PLACEHOLDER = 'assets/images/rostly-gray.png';

/** The picture's address in the size asked for. Pictures of other hosts have one size only. */
export function getProfilePic(
  picture: (Partial<Picture> & { readonly error?: unknown }) | null | undefined,
  size = 'w_300,h_300',
): string {
  const url = picture?.url;
  if (!url || picture.error) {
    return PLACEHOLDER;
  }
  const prefix = url.slice(0, PREFIX_LENGTH);
  return prefix.length === PREFIX_LENGTH && prefix.endsWith('/') ? `${prefix}${size}/${url.slice(PREFIX_LENGTH)}` : url;
}
