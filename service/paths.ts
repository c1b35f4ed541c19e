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
  /** PUT takes what a tester tells of a problem; its photos and videos come one by one. */
  bugReport: '/bug_reports/:id',
  bugReportFile: '/bug_reports/:id/files/:index',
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
  /** The bank's page on which its customers let others know who they are. */
  olvaId: '/olva_id',
  /** Stands in for the bank's app. */
  olvaIdApp: '/olva_id/app',
  /** POST trades the bank's code for a session. */
  olvaIdSessions: '/olva_id/sessions',
  /** POST trades a link from the bank's app for a session. */
  olvaIdLinkSessions: '/olva_id/link_sessions',
  olvaIdAttachment: '/olva_id/attachment',
  olvaIdAttachmentConfirm: '/olva_id/attachment/confirm',
  /** POST takes over what the customer has changed at the bank. */
  olvaIdProfileSync: '/olva_id/profile_sync',
  appleIdSessions: '/apple_id/sessions',
  profile: '/profile',
  customerSegments: '/customer_segments',
  customerSegment: '/customer_segments/:segment',
  /** POST has a code sent that confirms the deletion. */
  accountDeletion: '/account/deletion',
  /** POST trades that code for the end of the account. */
  accountDeletionCode: '/account/deletion/code',
  /** Under it lie the pages to which the configuration's links lead. */
  site: '/site',
} as const;
