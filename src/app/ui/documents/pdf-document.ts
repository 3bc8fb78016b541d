export interface PdfEvents {
  /** Something of the document arrived; it isn't shown yet. */
  onProgress(): void;
  /** A page, or its text, can be seen, or there is nothing more to wait for. */
  onShown(): void;
}

/**
 * Shows all pages of a PDF document, as wide as the scrolling box, and gives the way to end it. The box must be
 * positioned absolutely and hold one empty element. Loads the PDF library, which is large, with the first document.
 */
export async function showPdf(box: HTMLDivElement, address: string, events: PdfEvents): Promise<() => void> {
  // The viewer takes the library from where its first import puts it.
  const { AnnotationMode, GlobalWorkerOptions, getDocument } = await import('pdfjs-dist/legacy/build/pdf.mjs');
  const { EventBus, LinkTarget, PDFLinkService, PDFViewer } = await import('pdfjs-dist/legacy/web/pdf_viewer.mjs');
  GlobalWorkerOptions.workerSrc = new URL('pdf-worker.js', document.baseURI).href;

  const eventBus = new EventBus();
  const linkService = new PDFLinkService({
    eventBus,
    externalLinkTarget: LinkTarget.BLANK,
    externalLinkRel: 'noopener noreferrer',
  });
  const viewer = new PDFViewer({
    container: box,
    eventBus,
    linkService,
    removePageBorders: true,
    annotationMode: AnnotationMode.ENABLE,
  });
  linkService.setViewer(viewer);
  eventBus.on('pagesinit', () => (viewer.currentScaleValue = 'page-width'));
  eventBus.on('pagerendered', () => events.onShown());
  eventBus.on('textlayerrendered', () => events.onShown());

  // Fetched here: the library leaves a refusal uncaught when it comes before its worker is ready.
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`The document was refused with ${reply.status}`);
  const loading = getDocument({
    data: await reply.arrayBuffer(),
    wasmUrl: new URL('assets/pdf/', document.baseURI).href,
  });
  loading.onProgress = () => events.onProgress();
  try {
    const pdf = await loading.promise;
    // The viewer asks for all these, and logs an error if the document is ended while it waits for one.
    const pages = Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1));
    await Promise.all([pdf.getDownloadInfo(), ...pages, pdf.getOptionalContentConfig(), pdf.getMetadata()]);
    viewer.setDocument(pdf);
    linkService.setDocument(pdf);
    events.onShown();
  } catch (error) {
    void loading.destroy();
    throw error;
  }
  return () => {
    viewer.setDocument(null);
    void loading.destroy();
  };
}
