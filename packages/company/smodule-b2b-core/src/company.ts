import type {CompanyDTO} from './server';

export type B2BCompany = {
  readonly id: number;
  /** 10 digits for an organisation, 12 for a sole proprietor. */
  readonly inn: string;
  readonly kpp: string;
  readonly name: string;
  readonly shortName: string;
  readonly address: string;
};

export type Companies = ReadonlyMap<number, B2BCompany>;

export const toCompany = ({id, inn, kpp, legalName, legalAddress, shortName}: CompanyDTO): B2BCompany => ({
  id,
  inn,
  kpp: kpp ?? '',
  name: legalName,
  shortName: shortName ?? '',
  address: legalAddress ?? '',
});

/** Keeps the order of the response. */
export const mapCompanies = (companies: readonly CompanyDTO[]): Companies =>
  new Map(companies.map(company => [company.id, toCompany(company)]));
