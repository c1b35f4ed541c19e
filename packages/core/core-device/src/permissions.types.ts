export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

export type PermissionGroup = 'location' | 'microphone' | 'idfa';

/** Both return a status for each permission in the group, or an empty list if the system has none for it. */
export type PermissionsPlatform = {
  readonly check: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
  readonly request: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
};
