export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

export type PermissionGroup = 'location' | 'microphone' | 'idfa';

/** Both answer a status for each permission that the system has for the group, none where it has none. */
export type PermissionsPlatform = {
  readonly check: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
  readonly request: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
};
