import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip} from '@lmco/dsgn-sstm/views';
import {useCallback, useEffect, useRef} from 'react';
import {ScrollView} from 'react-native';
import {t} from '../texts';

type Props<Name extends string> = {
  readonly tabs: readonly {readonly name: Name; readonly text: string}[];
  readonly current: Name;
  readonly onSelect: (name: Name) => void;
};

/**
 * Tabs of the favourites lists. They don't all fit on a narrow phone, so the row scrolls to the selected one.
 */
export const ListTabs = <Name extends string>({tabs, current, onSelect}: Props<Name>) => {
  const {styles} = useStyles(stylesheet);
  const row = useRef<ScrollView>(null);
  const isLast = current === tabs.at(-1)?.name;
  const show = useCallback(
    (animated: boolean) =>
      isLast ? row.current?.scrollToEnd({animated}) : row.current?.scrollTo({x: 0, animated}),
    [isLast],
  );
  useEffect(() => show(true), [show]);
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => show(false)}
      contentContainerStyle={styles.tabs}
      role="tablist"
      aria-label={t('accessibility.tabs')}
    >
      {tabs.map(({name, text}) => (
        <Chip
          key={name}
          size="l"
          label={{text, style: name === current ? 'semibold' : 'regular'}}
          isActive={name === current}
          accessibilityRole="tab"
          onPress={() => onSelect(name)}
          prefixTestID={`FavoritesTab.${name}`}
        />
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  tabs: {
    gap: paddings.x3,
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x2,
    paddingBottom: paddings.x6,
  },
}));
