/** One entry of a side menu. Sub-menus are one level deep. */
export interface SideMenuItem {
  readonly title: string;
  /** Two classes of the icon font. */
  readonly icon?: string;
  /** What the entry is known by; two entries may open the same thing. */
  readonly path: string;
  /** The page it opens; workers' entries are looked up by `path`. */
  readonly navigateUrl?: string;
  readonly expand?: boolean;
  readonly forApprovedUserOnly?: boolean;
  readonly forNonApprovedUserOnly?: boolean;
  readonly forHomeCareClientOnly?: boolean;
  /** Not on screens of at most 767 px. */
  readonly mobHidden?: boolean;
  readonly subMenu?: readonly SideMenuItem[];
  /** Shown beside the title, also when it is 0; set by `checkForValidation`. */
  readonly count?: number;
}
