import {endpoint, getErrorHumanMessage} from '@lmco/smodule-http';
import {t} from './texts';

export const changePhonePath = (shipmentNumber: string) =>
  endpoint`post-ordering/shipments/${{shipmentNumber}}/phone`;

/** Returns the message for the customer if a phone number wasn't saved. */
export const getFailureText = ({body}: {readonly body?: string | undefined}): string =>
  getErrorHumanMessage(body ?? '') || t('errors.somethingWentWrong');
