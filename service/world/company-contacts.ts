import {COMPANY_IDS} from './companies';

/** Whom to call at a company when nobody buys for it any more. */
export interface CompanyContact {
  id: number;
  type: 'COMMERCIAL' | 'FINANCIAL' | 'ADMINISTRATIVE';
  fullName: string;
  phone: string;
  email: string;
  editable: boolean;
}

/** Only the large company has named somebody. */
export const createCompanyContacts = () => {
  const contacts = new Map<number, CompanyContact[]>([
    [
      COMPANY_IDS.horizon,
      [
        {
          id: 701,
          type: 'FINANCIAL',
          fullName: 'Счетоводова Инна Павловна',
          phone: '+79000007001',
          email: 'buh@example.ru',
          editable: true,
        },
      ],
    ],
  ]);
  const of = (companyId: number): readonly CompanyContact[] => contacts.get(companyId) ?? [];
  return {
    of,
    /** The same person given twice is one: the first answer may have been lost. */
    add(companyId: number, given: Omit<CompanyContact, 'id' | 'editable'>): CompanyContact {
      const known = of(companyId).find(
        ({type, phone, email}) => type === given.type && phone === given.phone && email === given.email,
      );
      if (known) return known;
      const contact = {...given, id: 702 + companyId + of(companyId).length, editable: true};
      contacts.set(companyId, [...of(companyId), contact]);
      return contact;
    },
  };
};
