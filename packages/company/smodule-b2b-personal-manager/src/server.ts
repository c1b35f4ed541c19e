import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const PersonalManagerSchema = z.object({
  id: z.number(),
  fullName: z.string(),
  email: z.string(),
  phone: z.string(),
});
export type PersonalManager = z.infer<typeof PersonalManagerSchema>;

export const PersonalManagerHttpSchema = {
  key: 'B2BPersonalManager',
  /** Not every company has a manager. */
  shape: z.object({data: z.nullish(PersonalManagerSchema)}),
};
export type PersonalManagerAnswer = z.infer<typeof PersonalManagerHttpSchema.shape>;

export const managerPath = (companyId: number) => endpoint`b2b/companies/${{companyId}}/manager`;
