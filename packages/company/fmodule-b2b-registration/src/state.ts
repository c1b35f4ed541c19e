import type {LegalEntity, RegisteredCompany} from './server';

export const StateType = {
  IDLE: 'IDLE',
  COMPANY_INFO_LOADING: 'COMPANY_INFO_LOADING',
  COMPANY_INFO_READY: 'COMPANY_INFO_READY',
  CHECK_COMPANY_LOADING: 'CHECK_COMPANY_LOADING',
  COMPANY_EXIST: 'COMPANY_EXIST',
  REGISTER_COMPANY_LOADING: 'REGISTER_COMPANY_LOADING',
} as const;
export type StateType = (typeof StateType)[keyof typeof StateType];

/** The error that is shown below the field. */
export type InnError = 'empty' | 'short' | 'wrong' | 'unknown' | 'notLoaded';

export type RegisterForm = {
  /** Digits only. */
  readonly inn: string;
  readonly innError: InnError | null;
  /** The company with this INN. Only the company that is shown here can be registered. */
  readonly company: LegalEntity | null;
};

/** A link to customer support. */
export type Contact = {readonly kind: 'email' | 'phone'; readonly url: string; readonly text: string};

export type AccessForm = {
  readonly company: RegisteredCompany;
  readonly code: string;
  /** The error that is shown below the code. */
  readonly error: string | null;
  readonly isSending: boolean;
  readonly contacts: readonly Contact[];
};

export type Benefit = {readonly type: string; readonly text: string};

export type Data = {
  readonly form: RegisterForm;
  readonly benefits: readonly Benefit[];
  /** Where the customer came from, for analytics. */
  readonly source: string | undefined;
};
type DataWithAccess = Data & {readonly accessForm: AccessForm};

export type State =
  | {readonly type: Exclude<StateType, 'COMPANY_EXIST'>; readonly data: Data}
  | {readonly type: 'COMPANY_EXIST'; readonly data: DataWithAccess};

export const makeForm = (inn = '', innError: InnError | null = null): RegisterForm => ({
  inn,
  innError,
  company: null,
});

const getCommonData = ({form, benefits, source}: Data): Data => ({form, benefits, source});

export const makeIdle = (data: Data): State => ({type: 'IDLE', data: getCommonData(data)});
export const makeCompanyInfoLoading = (data: Data): State => ({
  type: 'COMPANY_INFO_LOADING',
  data: getCommonData(data),
});
export const makeCompanyInfoReady = (data: Data): State => ({
  type: 'COMPANY_INFO_READY',
  data: getCommonData(data),
});
export const makeCheckCompanyLoading = (data: Data): State => ({
  type: 'CHECK_COMPANY_LOADING',
  data: getCommonData(data),
});
export const makeCompanyExist = (data: Data, accessForm: AccessForm): State => ({
  type: 'COMPANY_EXIST',
  data: {...getCommonData(data), accessForm},
});
export const makeRegisterCompanyLoading = (data: Data): State => ({
  type: 'REGISTER_COMPANY_LOADING',
  data: getCommonData(data),
});
