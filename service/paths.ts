/** Every address that the service answers at, in one place. The app's own table of paths says the same. */
export const servicePaths = {
  configuration: '/configuration',
  featureFlags: '/ab/v1/multiple-entity-split',
  codePushFlag: '/ab/v1/multiple_features_split',
  identifyDevice: '/devices/identify',
  resolveDeeplink: '/deeplinks/resolve',
  connectivityProbe: '/generate_204',
  publicIp: '/ip',
  /** POST asks for a code by SMS. */
  phoneCode: '/phone_confirmations',
  /** POST trades the code for a session. */
  sessions: '/sessions',
  /** DELETE ends the session that the request is signed with. */
  currentSession: '/sessions/current',
  /** GET tells whether a token still holds. */
  sessionByToken: '/sessions/:accessToken',
} as const;
