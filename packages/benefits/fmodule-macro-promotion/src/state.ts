import type {Product} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import type {MacroPromotionDTO, ShelfDTO, VideoConfig} from './server';

/** What loads after the page. A shelf that can't be filled is left out. */
type LoadedLater = {readonly isLoading?: boolean};

type ShelfContent = {
  readonly STORES: LoadedLater & {readonly stores?: readonly Store[]};
  readonly PRODUCT_CAROUSEL: LoadedLater & {
    readonly products?: readonly Product[];
    readonly stores?: readonly Store[];
  };
  readonly RESTAURANTS: LoadedLater & {readonly instanceId?: string};
};

type ShelfOfDTO<DTO extends ShelfDTO> = DTO extends ShelfDTO
  ? {
      readonly type: DTO['type'];
      readonly data: DTO['data'] &
        Pick<DTO, 'tag' | 'title' | 'navigationLink'> &
        (DTO['type'] extends keyof ShelfContent ? ShelfContent[DTO['type']] : unknown);
    }
  : never;

export type Shelf = ShelfOfDTO<ShelfDTO>;
export type ShelfOf<Type extends Shelf['type']> = Extract<Shelf, {readonly type: Type}>;

export type PageData = {
  readonly title: string;
  readonly backgroundImage?: string | undefined;
  readonly videoConfig?: VideoConfig | undefined;
  readonly shelves: readonly Shelf[];
};

type SharedFields = {
  /** The customer's segments. The page isn't requested until they are known. */
  readonly segments?: readonly string[] | undefined;
  /** Whether the opening that was last reported succeeded. */
  readonly wasLastReportSuccess?: boolean | undefined;
  /** The store that the customer has pressed is being selected. */
  readonly isSelecting?: boolean;
};

export type State = SharedFields &
  (
    | {readonly type: 'Loading'; readonly data?: undefined}
    | {readonly type: 'Ready' | 'Refreshing'; readonly data: PageData}
    | {readonly type: 'Error'; readonly data: {readonly error: unknown}}
  );

type StateWithPage = Extract<State, {readonly type: 'Ready' | 'Refreshing'}>;

export const hasPage = (state: State): state is StateWithPage =>
  state.type === 'Ready' || state.type === 'Refreshing';

/** Returns what the shelf is filled with. It distinguishes shelves of the same type. */
export const getContentKey = ({type, data}: Shelf): string | undefined => {
  if (type === 'STORES') return data.labelCode;
  if (type === 'PRODUCT_CAROUSEL') return data.id;
  return type === 'RESTAURANTS' ? data.selectionId : undefined;
};

/**
 * The position of a shelf and the key of its content, to check that the page hasn't changed since the
 * request.
 */
export type ShelfPlace = {readonly index: number; readonly key: string};

const updateShelf =
  <const Type extends keyof ShelfContent>(type: Type) =>
  (state: State, data: ShelfContent[Type], {index, key}: ShelfPlace): State => {
    if (!hasPage(state)) return state;
    const shelf = state.data.shelves[index];
    if (shelf?.type !== type || getContentKey(shelf) !== key) return state;
    const filled = {...shelf, data: {...shelf.data, ...data}} as Shelf;
    const shelves = state.data.shelves.map((other, place) => (place === index ? filled : other));
    return {...state, data: {...state.data, shelves}};
  };

export const updateStoresShelf = updateShelf('STORES');
export const updateProductsShelf = updateShelf('PRODUCT_CAROUSEL');
export const updateRestaurantsShelf = updateShelf('RESTAURANTS');

const makeShelf = ({type, data, tag, title, navigationLink}: ShelfDTO): Shelf =>
  ({type, data: {...data, tag, title, navigationLink}}) as Shelf;

/** Fills a shelf with its previous content until the new one has loaded. */
const withPreviousContent = (shelf: Shelf, known: readonly Shelf[]): Shelf => {
  const key = getContentKey(shelf);
  if (key === undefined) return shelf;
  const before = known.find(
    ({type, data}) => type === shelf.type && getContentKey({type, data} as Shelf) === key,
  );
  return {
    ...shelf,
    data: before ? {...before.data, ...shelf.data} : {...shelf.data, isLoading: true},
  } as Shelf;
};

export const makePageData = (page: MacroPromotionDTO, known: readonly Shelf[]): PageData => ({
  title: page.title,
  backgroundImage: page.image ?? page.imageUrlL ?? page.imageUrlM ?? page.imageUrlS,
  videoConfig: page.video,
  shelves: page.content.map(dto => withPreviousContent(makeShelf(dto), known)),
});

const isWaitingForStores = ({type, data}: Shelf): boolean => type === 'STORES' && data.isLoading === true;

export const selectShelvesTags = (shelves: readonly Shelf[]): readonly string[] =>
  shelves.flatMap(({data: {tag}}) => tag || []);

/** The state for the view. The page stays hidden until all its stores have loaded. */
export const selector = (state: State) => {
  const isLoading =
    state.type === 'Loading' || (hasPage(state) && state.data.shelves.some(isWaitingForStores));
  const page = hasPage(state) && !isLoading ? state.data : undefined;
  return {
    isLoading,
    isRefreshing: state.type === 'Refreshing',
    hasData: page !== undefined,
    error: state.type === 'Error' ? state.data.error : null,
    title: page?.title ?? null,
    backgroundImage: page?.backgroundImage ?? null,
    videoConfig: page?.videoConfig,
    shelves: page?.shelves ?? null,
    headerType: page?.backgroundImage ? ('absolute' as const) : ('sticky' as const),
  };
};
export type ViewState = ReturnType<typeof selector>;
