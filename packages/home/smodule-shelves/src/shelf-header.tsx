import {createStyleSheet, ERoundings, useStyles} from '@lmco/dsgn-sstm';
import {BlockHeader, Photo, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** Corner radius of the cards around shelves. */
export const SHELF_CONTAINER_BORDER_RADIUS = ERoundings.x10;

export type ShelfHeaderProps = {
  readonly title: string;
  readonly subtitle?: string;
  readonly imageUrl?: string;
  /** Number of all stores of the shelf. */
  readonly shopsCount?: number;
  readonly onShowAll?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/** Title of a shelf, with a button that opens the whole list. */
export const ShelfHeader = memo((props: ShelfHeaderProps) => {
  const {title, subtitle, imageUrl, shopsCount, onShowAll, style, testID} = props;
  const {styles} = useStyles(stylesheet);
  const image = usePicture(imageUrl);
  return (
    <BlockHeader
      title={title}
      subtitle={subtitle}
      isShelf
      side={shopsCount ? <Typography.BodyM style={styles.count}>{shopsCount}</Typography.BodyM> : undefined}
      onMorePress={onShowAll}
      style={[styles.header, style]}
      testID={testID}
    >
      {image && <Photo source={image} width={44} />}
    </BlockHeader>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  header: {paddingHorizontal: paddings.x8},
  count: {color: colors.text.textTertiary},
}));
