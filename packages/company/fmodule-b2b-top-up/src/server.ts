import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';

const text = z.string();

export const LxRequisitesHttpSchema = {
  key: 'B2BLXRequisites',
  /** Details of the account that companies pay to. */
  shape: z.object({
    lxRequisites: z.object({
      companyName: text,
      companyAddress: text,
      companyInn: text,
      companyKpp: text,
      companySettlementAcc: text,
      companyBik: text,
      companyBankTypeName: text,
    }),
  }),
};
export type LxRequisitesAnswer = z.infer<typeof LxRequisitesHttpSchema.shape>;
export type LxRequisites = LxRequisitesAnswer['lxRequisites'];

/** Both files are PDFs. */
export const invoiceFilePath = (companyId: number, amount: number) =>
  withQuery(endpoint`b2b/companies/${{companyId}}/invoices/file`, {amount});
export const requisitesFilePath = () => endpoint`b2b/requisites/file`;
