/** Business pages that bring no toolbar of their own: their frame draws it. */
export const viewsWithoutToolbar: readonly string[] = [
  'home',
  'old-home',
  'shift-requests',
  'recurrent-shifts',
  'missing-ratings',
  'full-calender',
];
