import * as z from '@lmco/core-schema';

const SubdivisionSchema = z.object({address: z.string(), kpp: z.nullish(z.string()), name: z.string()});
export type Subdivision = z.infer<typeof SubdivisionSchema>;

export const CompanySubdivisionResultSchema = {
  key: 'B2BCompanySubdivision',
  shape: z.object({data: z.validItems(SubdivisionSchema)}),
};
export type CompanySubdivisionAnswer = z.infer<typeof CompanySubdivisionResultSchema.shape>;

const OperatorSchema = z.object({
  id: z.string(),
  name: z.string(),
  /** Whether the operator also connects companies that have no account with it yet. */
  optionalEdmId: z.nullish(z.boolean()),
});
export type Operator = z.infer<typeof OperatorSchema>;

export const EdmOperatorsResultSchema = {
  key: 'B2BEdmOperators',
  shape: z.object({data: z.validItems(OperatorSchema)}),
};
export type EdmOperatorsAnswer = z.infer<typeof EdmOperatorsResultSchema.shape>;
