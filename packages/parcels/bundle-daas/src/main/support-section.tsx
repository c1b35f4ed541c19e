import {ConnectedSupportBlock} from '@lmco/fmodule-support-contacts/views';

/** Somebody who helps, for whoever has a question before or after the parcel. */
export const SupportSection = () => <ConnectedSupportBlock source="daas_main_page" />;
