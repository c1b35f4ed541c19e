/** Every address that the service answers at, in one place. The app's own table of paths says the same. */
export const servicePaths = {
  configuration: '/configuration',
  featureFlags: '/ab/v1/multiple-entity-split',
  codePushFlag: '/ab/v1/multiple_features_split',
  identifyDevice: '/devices/identify',
  resolveDeeplink: '/deeplinks/resolve',
  /** POST takes events; GET tells where they go. */
  analytics: '/analytics',
  clickstream: '/clickstream',
  errorReports: '/error_reports',
  /** POST hears of starts and opened links. */
  attribution: '/attribution',
  /** POST trades a short link for the app link that it stands for. */
  attributionLinks: '/attribution/links',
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
  profile: '/profile',
  customerSegments: '/customer_segments',
  customerSegment: '/customer_segments/:segment',
  /** POST has a code sent that confirms the deletion. */
  accountDeletion: '/account/deletion',
  /** POST trades that code for the end of the account. */
  accountDeletionCode: '/account/deletion/code',
} as const;
