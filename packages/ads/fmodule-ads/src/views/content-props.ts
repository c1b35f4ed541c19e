import type {ContentOf, ContentType} from '../state';
import type {AdsActions} from './use-actions';

export type ContentProps<Type extends ContentType> = {
  readonly content: ContentOf<Type>;
  readonly actions: AdsActions;
  /** True while the ads are visible. The carousel turns by itself then. */
  readonly isAutoScrollEnabled: boolean;
  readonly testID?: string | undefined;
};
