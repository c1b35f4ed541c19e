import {endpoint, getErrorHumanMessage as findHumanMessage} from '@lmco/smodule-http';
import {t} from './texts';

export const changeCommentPath = (shipmentNumber: string) =>
  endpoint`post-ordering/shipments/${{shipmentNumber}}/comment`;

/** Returns the message for the customer if a comment wasn't saved. */
export const getErrorHumanMessage = ({body}: {readonly body?: string | undefined}): string =>
  findHumanMessage(body ?? '') || t('errors.somethingWentWrong');
