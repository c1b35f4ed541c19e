import type {ServiceContext} from '../context';
import {COMPANY_IDS, entities, findLegalEntity} from './companies';

/** A branch of a company with its own address. */
export interface Subdivision {
  name: string;
  address: string;
  /** Missing for some branches. */
  kpp?: string;
}

/** Operators that exchange electronic documents between companies. */
export const operators = [
  {id: 'bumagolet', name: 'Бумаголёт', accountLink: 'https://bumagolet.example/cabinet'},
  {id: 'sinyaya-pechat', name: 'Синяя печать', accountLink: 'https://sinyaya-pechat.example'},
  {id: 'reestrik', name: 'Реестрик'},
  {id: 'gerbovy-list', name: 'Гербовый лист'},
  {id: 'skoraya-podpis', name: 'Скорая подпись'},
] as const;
export type OperatorId = (typeof operators)[number]['id'];

const branches: Readonly<Record<string, readonly Subdivision[]>> = {
  [entities.horizon.inn]: [
    {
      name: 'Склад ООО «Ровный горизонт»',
      address: '420032, Республика Татарстан, город Казань, улица Гладилова, дом 27',
      kpp: '001245001',
    },
    {
      name: 'Филиал ООО «Ровный горизонт» в Арске',
      address: '422000, Республика Татарстан, город Арск, улица Сызганова, дом 9',
    },
    {
      name: 'Филиал ООО «Ровный горизонт» в Лаишеве',
      address: '422610, Республика Татарстан, город Лаишево, улица Чернышевского, дом 14',
    },
  ],
};

/** Returns the head office first, then the branches. */
export const subdivisionsOf = (inn: string): readonly Subdivision[] => {
  const entity = findLegalEntity(inn);
  if (!entity) return [];
  const {legalName: name, legalAddress: address, kpp} = entity;
  return [{name, address, ...(kpp ? {kpp} : {})}, ...(branches[inn] ?? [])];
};

type RouteState = 'invitation_sent' | 'processing' | 'connected' | 'declined';

interface Connection {
  companyId: number;
  operatorId: OperatorId;
  branch: Subdivision;
  requestedAt: number;
  /** The operator didn't find the company. */
  isDeclined?: boolean;
}

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const SHOWN_AS_SENT_MS = 5 * MINUTE_MS;
const INVITED_AFTER_MS = HOUR_MS;
/** The time until the company has accepted the invitation. */
const CONNECTED_AFTER_MS = 24 * HOUR_MS;

/** Companies that exchange documents electronically or have requested it. */
export const createCompanyExchange = (context: ServiceContext) => {
  const {horizon, galeev} = COMPANY_IDS;
  const startedAt = context.now();
  const [office, store] = subdivisionsOf(entities.horizon.inn) as [Subdivision, Subdivision];
  const [home] = subdivisionsOf(entities.galeev.inn) as [Subdivision];
  const connections: Connection[] = [
    {companyId: horizon, operatorId: 'sinyaya-pechat', branch: office, requestedAt: startedAt - 3 * HOUR_MS},
    {
      companyId: horizon,
      operatorId: 'reestrik',
      branch: store,
      requestedAt: startedAt - 50 * HOUR_MS,
      isDeclined: true,
    },
    {companyId: galeev, operatorId: 'bumagolet', branch: home, requestedAt: startedAt - 900 * HOUR_MS},
  ];

  const stateOf = ({requestedAt, isDeclined}: Connection): RouteState => {
    const age = context.now() - requestedAt;
    if (isDeclined) return 'declined';
    if (age >= CONNECTED_AFTER_MS) return 'connected';
    return age >= INVITED_AFTER_MS ? 'invitation_sent' : 'processing';
  };
  const of = (companyId: number) => connections.filter(one => one.companyId === companyId);
  const isSame = (one: Subdivision, other: Subdivision) =>
    one.kpp === other.kpp && one.address === other.address;

  const branchOf = (all: readonly Connection[]) => {
    const [{branch, requestedAt}] = all as [Connection];
    const states = all.map(stateOf);
    const isSent = context.now() - requestedAt < SHOWN_AS_SENT_MS;
    const state = states.includes('connected')
      ? 'connected'
      : states.every(one => one === 'declined')
        ? 'declined'
        : isSent
          ? 'sent'
          : 'processing';
    return {
      name: branch.name,
      address: branch.address,
      kpp: branch.kpp ?? '',
      connected: state === 'connected',
      state,
      routes: all.map((connection, index) => ({
        counterpartyId: `${connection.companyId}-${index}`,
        state: stateOf(connection),
        operator: operators.find(({id}) => id === connection.operatorId)!,
      })),
    } as const;
  };

  return {
    isConnected: (companyId: number): boolean => of(companyId).some(one => stateOf(one) === 'connected'),
    /** Returns only branches with a request. */
    branchesOf(companyId: number) {
      const all = of(companyId);
      const isFirst = ({branch}: Connection, index: number) =>
        all.findIndex(one => isSame(one.branch, branch)) === index;
      return all.filter(isFirst).map(({branch}) => branchOf(all.filter(one => isSame(one.branch, branch))));
    },
    /**
     * Sends a request to an operator. Returns `false` if there already is one. After a refusal, a new one is
     * possible.
     */
    connect(companyId: number, operatorId: OperatorId, branch: Subdivision): boolean {
      const known = of(companyId).find(
        one => one.operatorId === operatorId && isSame(one.branch, branch) && !one.isDeclined,
      );
      if (known) return false;
      connections.push({companyId, operatorId, branch, requestedAt: context.now()});
      return true;
    },
  };
};
