type Data = {
  /** Whether the company is a sole proprietor, not an organisation. */
  readonly isIndividual: boolean;
};
type FormData = Data & {
  readonly formId: string;
  /** Whether the company has the new requisites now. */
  readonly isAdded?: boolean;
};

export const EStateType = {
  IDLE: 'IDLE',
  FORM_SPAWNED: 'FORM_SPAWNED',
  LOADING: 'LOADING',
  READY: 'READY',
} as const;

export type State =
  | {readonly type: 'IDLE'; readonly data: Data}
  | {readonly type: 'FORM_SPAWNED' | 'LOADING' | 'READY'; readonly data: FormData};
export type FormState = Exclude<State, {type: 'IDLE'}>;

export const makeIdleState = (isIndividual: boolean): State => ({type: 'IDLE', data: {isIndividual}});
export const makeFormSpawnedState = ({data}: State, formId: string): FormState => ({
  type: 'FORM_SPAWNED',
  data: {...data, formId},
});
export const makeLoadingState = ({data}: FormState): FormState => ({type: 'LOADING', data});
export const makeReadyState = ({data}: FormState): FormState => ({type: 'READY', data});
export const makeAddedState = ({data}: FormState): FormState => ({
  type: 'READY',
  data: {...data, isAdded: true},
});

export const getCreateRequisitesProps = (state: State) => ({
  formId: state.type === 'IDLE' ? '' : state.data.formId,
  isLoading: state.type === 'LOADING',
  isIndividual: state.data.isIndividual,
});
