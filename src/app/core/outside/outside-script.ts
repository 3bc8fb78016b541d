const scripts = new Map<string, Promise<void>>();

/** Runs another company's script, once; after a failure the next call tries again. */
export function addScript(address: string): Promise<void> {
  const known = scripts.get(address);
  if (known) return known;
  const loading = new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.async = true;
    script.onload = () => resolve();
    script.onerror = () => {
      scripts.delete(address);
      script.remove();
      reject(new Error(`Could not load ${new URL(address).host}`));
    };
    document.head.append(script);
  });
  scripts.set(address, loading);
  return loading;
}
