import {ConnectedSupportBlock} from '@lmco/fmodule-support-contacts/views';

/** Contacts of the support team. */
export const SupportSection = () => <ConnectedSupportBlock source="daas_main_page" />;
