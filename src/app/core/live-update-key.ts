/**
 * The public half of the key that signs live updates. Without it the installed app takes none. It stands apart because
 * the phone shells are built with it as well (capacitor.config.ts).
 */
export const LIVE_UPDATE_KEY: string = '';
