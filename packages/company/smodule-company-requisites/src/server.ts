import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

type Id = string | number;
export const companyDocumentsPath = (companyId: Id) => endpoint`b2b/companies/${{companyId}}/documents`;
export const shipmentAttributesPath = (shipmentNumber: string) =>
  endpoint`shipments/${{shipmentNumber}}/attributes`;

const text = z.nullish(z.string());

/** The requisites of the buyer and of the consignee. */
export const CompanyDocumentSchema = z.object({
  id: z.number(),
  name: z.string(),
  inn: z.string(),
  kpp: text,
  bik: text,
  bank: text,
  correspondentAccount: text,
  operatingAccount: text,
  address: text,
  companyConsigneeName: text,
  companyConsigneeKpp: text,
  companyConsigneeAddress: text,
  /** Whether documents are exchanged electronically. */
  existingEdm: z.boolean(),
  /** The payment method whose invoice uses exactly these requisites. */
  paymentTool: z.object({id: z.number()}),
});
export type B2BRequisites = z.infer<typeof CompanyDocumentSchema>;

export const CompanyDocumentsHttpSchema = {
  key: 'B2BCompanyDocuments',
  shape: z.object({hasEdm: z.boolean(), companyDocuments: z.validItems(CompanyDocumentSchema)}),
};
export type CompanyDocumentsAnswer = z.infer<typeof CompanyDocumentsHttpSchema.shape>;

export const NewRequisitesHttpSchema = {
  key: 'B2BNewRequisitesDTO',
  shape: z.object({companyDocument: CompanyDocumentSchema}),
};
export type NewRequisitesAnswer = z.infer<typeof NewRequisitesHttpSchema.shape>;

export const ShipmentAttributesHttpSchema = {
  key: 'B2BShipmentAttributes',
  shape: z.object({
    data: z.object({
      /** Whether the store sells only to companies with electronic document exchange. */
      payOnlyWithEdm: z.boolean(),
      fullVatAvailable: z.nullish(z.boolean()),
    }),
  }),
};
export type ShipmentAttributesAnswer = z.infer<typeof ShipmentAttributesHttpSchema.shape>;
