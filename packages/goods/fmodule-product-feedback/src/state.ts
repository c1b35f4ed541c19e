import type {Product} from '@lmco/smodule-products';
import type {PaginationState} from '@lmco/utils-paginator';
import type {CommonState} from './common-state';
import type {ProductFeedbackBlockPlace} from './ids';
import type {Subscriber} from './messages';
import type {CanPostFeedback, EProductFeedbackSortingType, FeedbacksPage, ProductFeedback} from './server';

export const ECanPostFeedbackState = {IDLE: 'IDLE', LOADING: 'LOADING', LOADED: 'LOADED'} as const;
export const EActualFeedbackState = {
  IDLE: 'IDLE',
  LOADING: 'LOADING',
  LOADED: 'LOADED',
  LOAD_ERROR: 'LOAD_ERROR',
} as const;
export const EDeleteFeedbackState = {IDLE: 'IDLE', LOADING: 'LOADING'} as const;

export type CanPostFeedbackData = {
  readonly subscribers: readonly Subscriber[];
  /** Selects the version of the request. */
  readonly isReviewsCatalogEnabled: boolean;
};

/** Set if the customer or their review has changed since the request, so the response is outdated. */
type RequestData = {readonly isOutdated?: boolean};

export type CanPostFeedbackState =
  | {readonly type: 'IDLE'; readonly data: CanPostFeedbackData}
  | {readonly type: 'LOADING'; readonly data: CanPostFeedbackData & RequestData}
  | {readonly type: 'LOADED'; readonly data: CanPostFeedbackData & {readonly result: CanPostFeedback}};

export type ReviewViewData = {
  readonly isMine: boolean;
  readonly isInReview: boolean;
  readonly isBlocked: boolean;
  readonly avatarColor: string;
  readonly username?: string | undefined;
  readonly createdDate: string;
  readonly rating: number;
  /** Titles are empty unless the author has filled in several parts. */
  readonly comments: readonly {readonly title: string; readonly text: string}[];
};

export type ActualFeedbackState =
  | {readonly type: 'IDLE'}
  | {readonly type: 'LOADING'; readonly data: RequestData}
  | {
      readonly type: 'LOADED';
      readonly data: {
        readonly result: ProductFeedback | null;
        readonly actualFeedbackData?: ReviewViewData | undefined;
      };
    }
  | {readonly type: 'LOAD_ERROR'; readonly data: {readonly error: unknown}};

export type DeleteFeedbackState =
  | {readonly type: 'IDLE'}
  | {
      readonly type: 'LOADING';
      readonly data: {
        readonly feedbackId: string;
        /** The response was lost, so the customer's review is reloaded to see whether it is gone. */
        readonly isResponseLost?: boolean;
      };
    };

export type FeedbacksPaginatorState = PaginationState<readonly FeedbacksPage[]>;

export type SortItem = {
  readonly type: EProductFeedbackSortingType;
  readonly title: string;
  readonly active?: boolean;
};

export type FeedbacksListState = {
  readonly selectedSort: SortItem;
  /**
   * The next page failed to load. Only the customer can retry it, because `onEndReached` would retry forever.
   */
  readonly isNextPageFailed?: boolean;
};

export type CreateFeedbackState = {
  readonly formId: string | null;
  /** 0 means no score. */
  readonly score: number;
  readonly isLoading: boolean;
  /** The response was lost, so the customer's review is reloaded to see whether it was saved. */
  readonly isResponseLost?: boolean | undefined;
  /** The server is being asked whether the customer may write a review. The form opens after that. */
  readonly isFormOpening: boolean;
  /** The screen on which the customer waits for the form. The form doesn't open over any other screen. */
  readonly openingRoute?: string | undefined;
  readonly place: ProductFeedbackBlockPlace | null;
  readonly initialFormValues: {readonly score: number; readonly text: string};
  readonly isChangedText: boolean;
  readonly isChangedRating: boolean;
  readonly isConfirmCloseModalVisible: boolean;
  readonly withoutSubmitDisable: boolean;
  readonly isProductCardOpenedFromProductsFeedbackCarousel: boolean;
  readonly isFormOpenedDirectlyFromCarousel: boolean;
};

export type FeedbackScore = {
  readonly score: number;
  readonly feedbackCount: number;
  readonly commentCount: number;
};

export type State = {
  readonly product: Product;
  readonly feedbackScore: FeedbackScore;
  /**
   * The last known result of the two states below. It stays visible while they reload, so that nothing on the
   * screen jumps.
   */
  readonly shown?:
    | {
        readonly canWriteReview: boolean;
        readonly own: ReviewViewData | undefined;
        /** `undefined` if the customer can't delete their review. */
        readonly deletableReviewId: string | undefined;
      }
    | undefined;
  readonly canPostFeedbackState: CanPostFeedbackState;
  readonly actualFeedbackState: ActualFeedbackState;
  readonly deleteFeedbackState: DeleteFeedbackState;
  readonly feedbacksListPaginatorState: FeedbacksPaginatorState;
  readonly feedbacksListState: FeedbacksListState;
  readonly commonState: CommonState;
  readonly createFeedbackState: CreateFeedbackState;
};
