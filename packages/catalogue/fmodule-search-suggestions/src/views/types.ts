import type {SearchBlock} from '../ids';
import type {PopularPhrase} from '../server';
import type {RealtimeItem, RecentItem} from '../state';

export type PressSuggestion = (text: string, index: number) => void;
export type PressHistory = (text: string, block: SearchBlock, index: number) => void;

export type SuggestionCardProps = Pick<RealtimeItem, 'searchResult' | 'searchResultFragments'> & {
  readonly index: number;
  readonly onPress: PressSuggestion;
  readonly testID?: string;
};

export type RecentSearchCardProps = {
  readonly item: RecentItem;
  readonly index: number;
  readonly onPress: PressHistory;
  readonly onRemove: (item: RecentItem) => void;
};

export type PopularRequestCardProps = {
  readonly item: PopularPhrase;
  readonly index: number;
  readonly onPress: PressHistory;
};
