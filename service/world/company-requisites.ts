import type {ServiceContext} from '../context';
import {COMPANY_IDS, entities} from './companies';
import {createCompanyExchange} from './company-exchange';
import {invoiceToolOf} from './payment-tools';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';

/** The buyer and recipient of the goods, as an invoice names them. */
export interface Requisites {
  id: number;
  companyId: number;
  name: string;
  inn: string;
  kpp: string | null;
  address: string;
  companyConsigneeName: string | null;
  companyConsigneeKpp: string | null;
  companyConsigneeAddress: string | null;
}

const {horizon, galeev} = entities;
const HORIZON = {companyId: COMPANY_IDS.horizon, name: horizon.legalName, inn: horizon.inn};

const initialRequisites: readonly Requisites[] = [
  {
    ...HORIZON,
    id: 7001,
    kpp: horizon.kpp,
    address: horizon.legalAddress,
    companyConsigneeName: horizon.legalName,
    companyConsigneeKpp: horizon.kpp,
    companyConsigneeAddress: horizon.legalAddress,
  },
  {
    ...HORIZON,
    id: 7002,
    kpp: horizon.kpp,
    address: horizon.legalAddress,
    companyConsigneeName: 'Склад ООО «Ровный горизонт»',
    companyConsigneeKpp: '001245001',
    companyConsigneeAddress: '420032, Республика Татарстан, город Казань, улица Гладилова, дом 27',
  },
  {
    id: 7003,
    companyId: COMPANY_IDS.galeev,
    name: galeev.legalName,
    inn: galeev.inn,
    kpp: null,
    address: galeev.legalAddress,
    companyConsigneeName: null,
    companyConsigneeKpp: null,
    companyConsigneeAddress: null,
  },
];

/** This retailer sells only to companies that exchange documents electronically. */
const ONLY_WITH_EXCHANGE = 'meshok-i-mera';
/** These retailers don't pay VAT, so companies can't reclaim it. */
const WITHOUT_VAT: readonly string[] = ['sosed-gosha', 'lunnaya-lavka'];

export const attributesOf = ({retailerId}: Pick<Store, 'retailerId'>) => {
  const slug = findRetailer(retailerId)?.slug ?? '';
  return {payOnlyWithEdm: slug === ONLY_WITH_EXCHANGE, fullVatAvailable: !WITHOUT_VAT.includes(slug)};
};

export const createCompanyRequisites = (context: ServiceContext) => {
  const exchange = context.store(createCompanyExchange);
  const all: Requisites[] = [...initialRequisites];
  const of = (companyId: number): readonly Requisites[] => all.filter(one => one.companyId === companyId);
  return {
    of,
    find: (companyId: number, id: number): Requisites | undefined => of(companyId).find(one => one.id === id),
    /** Adds the details only once, even if they are sent again. */
    add(fields: Omit<Requisites, 'id'>): Requisites {
      const known = of(fields.companyId).find(one =>
        Object.entries(fields).every(([key, value]) => one[key as keyof Requisites] === value),
      );
      if (known) return known;
      const added = {...fields, id: Math.max(...all.map(({id}) => id)) + 1};
      all.push(added);
      return added;
    },
    /** The details in the format of the app. */
    requisitesResponseOf: ({companyId, ...requisites}: Requisites) => ({
      ...requisites,
      existingEdm: exchange.current.isConnected(companyId),
      paymentTool: {id: invoiceToolOf(requisites.id)},
    }),
  };
};
