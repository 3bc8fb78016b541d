const plugins = new Map<string, object>();

/**
 * Works with a native plugin that only some builds of the phone app hold, and fails where it is missing. The plugin
 * itself can't be returned: a promise would take it for another promise.
 */
export async function withPlugin<P extends object, T>(name: string, use: (plugin: P) => Promise<T>): Promise<T> {
  const { Capacitor, registerPlugin } = await import('@capacitor/core');
  if (!Capacitor.isPluginAvailable(name)) throw new Error(`This build has no "${name}" plugin`);
  if (!plugins.has(name)) plugins.set(name, registerPlugin<P>(name));
  return use(plugins.get(name) as P);
}
