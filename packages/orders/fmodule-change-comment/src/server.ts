import {endpoint, getErrorHumanMessage as findHumanMessage} from '@lmco/smodule-http';
import {t} from './texts';

export const changeCommentPath = (shipmentNumber: string) =>
  endpoint`post-ordering/shipments/${{shipmentNumber}}/comment`;

/** What the customer reads when a comment isn't saved. */
export const getErrorHumanMessage = ({body}: {readonly body?: string | undefined}): string =>
  findHumanMessage(body ?? '') || t('errors.somethingWentWrong');
