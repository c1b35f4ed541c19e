import {COMPANY_IDS} from './companies';

/** A contact at the company, for when it has no representatives any more. */
export interface CompanyContact {
  id: number;
  type: 'COMMERCIAL' | 'FINANCIAL' | 'ADMINISTRATIVE';
  fullName: string;
  phone: string;
  email: string;
  editable: boolean;
}

/** At the start, only the large company has a contact. */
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
  let lastId = 701;
  const of = (companyId: number): readonly CompanyContact[] => contacts.get(companyId) ?? [];
  return {
    of,
    /** Adds a contact only once, because a retry after a lost response sends the same one. */
    add(companyId: number, given: Omit<CompanyContact, 'id' | 'editable'>): CompanyContact {
      const known = of(companyId).find(
        ({type, phone, email}) => type === given.type && phone === given.phone && email === given.email,
      );
      if (known) return known;
      const contact = {...given, id: ++lastId, editable: true};
      contacts.set(companyId, [...of(companyId), contact]);
      return contact;
    },
  };
};
