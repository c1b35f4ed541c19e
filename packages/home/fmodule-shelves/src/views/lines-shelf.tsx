import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {ShelfBanner} from '@lmco/smodule-shelves';
import {SHELF_CONTAINER_BORDER_RADIUS} from '@lmco/smodule-shelves/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {ShelfOf, ShelfProps} from './shelf-props';
import {useOpenBanner} from './use-open-banner';

type LineProps = {readonly line: ShelfBanner; readonly onPress: (line: ShelfBanner) => void};

const Line = memo(({line, onPress}: LineProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {id, title, subtitle, image, backgroundColor} = line;
  return (
    <PressArea
      role="button"
      onPress={() => onPress(line)}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
      testID={`ShelfLine.${id}`}
    >
      <ShopEmblem uri={image} color={backgroundColor} size={44} />
      <View style={styles.texts}>
        <Typography.BodyLBold numberOfLines={1}>{title}</Typography.BodyLBold>
        {subtitle ? (
          <Typography.BodyM numberOfLines={1} style={styles.quiet}>
            {subtitle}
          </Typography.BodyM>
        ) : null}
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
});

/** Actions for the customer, one per line, such as repeating an order. */
export const LinesShelf = memo(({shelf, markAsVisible, testID}: ShelfProps<ShelfOf<'other'>>) => {
  const open = useOpenBanner();
  useEffect(markAsVisible, [markAsVisible]);
  return (
    <View testID={testID}>
      {shelf.data.map(line => (
        <Line key={line.id} line={line} onPress={open} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  line: {
    ...components.rowAI,
    gap: paddings.x6,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: SHELF_CONTAINER_BORDER_RADIUS,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
}));
