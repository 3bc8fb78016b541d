/**
 * Identifies the viewer's modal and keys the guard against opening it twice.
 */
export const BULLETIN_VIEWER_MODAL = 'bulletinViewer';
