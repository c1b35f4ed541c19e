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
  /** Picks the version of the request. */
  readonly isReviewsCatalogEnabled: boolean;
};

/** Somebody else has signed in since the service was asked: its answer says nothing any more. */
type Asked = {readonly isOutdated?: boolean};

export type CanPostFeedbackState =
  | {readonly type: 'IDLE'; readonly data: CanPostFeedbackData}
  | {readonly type: 'LOADING'; readonly data: CanPostFeedbackData & Asked}
  | {readonly type: 'LOADED'; readonly data: CanPostFeedbackData & {readonly result: CanPostFeedback}};

export type ReviewViewData = {
  readonly isMine: boolean;
  readonly isInReview: boolean;
  readonly isBlocked: boolean;
  readonly avatarColor: string;
  readonly username?: string | undefined;
  readonly createdDate: string;
  readonly rating: number;
  /** Titles are there only where the author has filled several parts. */
  readonly comments: readonly {readonly title: string; readonly text: string}[];
};

export type ActualFeedbackState =
  | {readonly type: 'IDLE'}
  | {readonly type: 'LOADING'; readonly data: Asked}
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
        /** The customer's own review is asked for, to see what came of it. */
        readonly isAnswerLost?: boolean;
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
  /** The next page didn't come. Only the customer asks for it again: the list's end would do so for ever. */
  readonly isMoreLost?: boolean;
};

export type CreateFeedbackState = {
  readonly formId: string | null;
  /** 0 means none. */
  readonly score: number;
  readonly isLoading: boolean;
  /** It was sent, and the customer's own review is asked for, to see what came of it. */
  readonly isAnswerLost?: boolean | undefined;
  /** The service is asked whether the customer may write; then the form opens. */
  readonly isOpening: boolean;
  /** The page on which the customer waits for the form. On another one it would be in the way. */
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
  /** What both of the next two said last. While they are asked again, nothing on the page comes and goes. */
  readonly shown?:
    | {
        readonly isWriting: boolean;
        readonly own: ReviewViewData | undefined;
        /** The own one's id; without it the customer can't take the review back. */
        readonly deletableId: string | undefined;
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
