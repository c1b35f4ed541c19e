import type {ComponentType} from 'react';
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

/** How suggestions look. */
export type CardSet = {
  readonly SuggestionCard: ComponentType<SuggestionCardProps>;
  readonly RecentSearchCard: ComponentType<RecentSearchCardProps>;
  readonly PopularRequestCard: ComponentType<PopularRequestCardProps>;
  readonly SectionTitle: ComponentType<{readonly children: string}>;
};
