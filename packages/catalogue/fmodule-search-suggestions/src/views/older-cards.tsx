import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {SearchBlock} from '../ids';
import {t} from '../texts';
import type {CardSet, PopularRequestCardProps, RecentSearchCardProps, SuggestionCardProps} from './types';

type LineProps = {
  readonly label: string;
  readonly onPress: () => void;
  readonly testID?: string | undefined;
  readonly children: ReactNode;
};

const Line = ({label, onPress, testID, children}: LineProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea aria-label={label} onPress={onPress} style={styles.line} testID={testID}>
      <Typography.BodyL numberOfLines={1}>{children}</Typography.BodyL>
    </PressArea>
  );
};

const SuggestionCard = memo(
  ({index, searchResult, searchResultFragments, onPress, testID}: SuggestionCardProps) => (
    <Line label={searchResult} onPress={() => onPress(searchResult, index)} testID={testID}>
      {searchResultFragments.map(({type, text}, place) =>
        type === 'bold' ? <Typography.BodyLBold key={place}>{text}</Typography.BodyLBold> : text,
      )}
    </Line>
  ),
);

const RecentSearchCard = memo(({item, index, onPress, onRemove}: RecentSearchCardProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {value} = item;
  return (
    <View style={styles.recent}>
      <Line
        label={value}
        onPress={() => onPress(value, SearchBlock.RECENT, index)}
        testID="RecentSearch-Card"
      >
        {value}
      </Line>
      <PressArea
        aria-label={`${t('accessibility.deleteBtn')}: ${value}`}
        onPress={() => onRemove(item)}
        style={styles.remove}
        testID="RecentSearch-Delete"
      >
        <Icon name={IconNames.lineCross16} size={16} color={theme.colors.text.textTertiary} />
      </PressArea>
    </View>
  );
});

const PopularRequestCard = memo(({item: {name}, index, onPress}: PopularRequestCardProps) => (
  <Line label={name} onPress={() => onPress(name, SearchBlock.POPULAR, index)} testID="PopularRequest-Card">
    {name}
  </Line>
));

const SectionTitle = ({children}: {readonly children: string}) => (
  <Typography.H3Bold role="heading">{children}</Typography.H3Bold>
);

export const olderCards: CardSet = {SuggestionCard, RecentSearchCard, PopularRequestCard, SectionTitle};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  line: {flexGrow: 1, flexShrink: 1, minHeight: 44, justifyContent: 'center', paddingHorizontal: paddings.x8},
  recent: components.rowAI,
  remove: {alignItems: 'center', justifyContent: 'center', width: 48, height: 44},
}));
