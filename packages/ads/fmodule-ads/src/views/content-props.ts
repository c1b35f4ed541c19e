import type {ContentOf, ContentType} from '../state';
import type {AdsActions} from './use-actions';

export type ContentProps<Type extends ContentType> = {
  readonly content: ContentOf<Type>;
  readonly actions: AdsActions;
  /** In sight: its pages turn by themselves. */
  readonly isAutoScrollEnabled: boolean;
  readonly testID?: string | undefined;
};
