// What a page's header shows beside its title.
export const MENU_AND_BELL = { showMenu: true, showNotification: true } as const;
export const BELL = { showNotification: true } as const;
