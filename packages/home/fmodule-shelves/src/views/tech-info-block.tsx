/*
 * Shows a shelf that consists of a text banner instead of stores. `TechInfoShelf` takes the title
 * and subtitle out of the shelf and hands them to `TechInfoBlock`, which knows nothing about
 * shelves and can be drawn without one.
 */
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {SHELF_CONTAINER_BORDER_RADIUS} from '@lmco/smodule-shelves/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {ShelfOf, ShelfProps} from './shelf-props';

type Props = {readonly title: string; readonly subTitle?: string | null | undefined};

/**
 * Kept outside the component, so that each render passes the same object.
 */
const ATTENTION = {source: EIllustrations.Illustration3DAttention36, width: 36, height: 36};

/** A message of the server to all customers, for example about maintenance, weather or holidays. */
export const TechInfoBlock = memo(({title, subTitle}: Props) => {
  const {styles} = useStyles(stylesheet);
  // A `null` subtitle becomes `undefined` for the banner, while an empty string is passed on as it
  // is.
  return (
    <View style={styles.block}>
      <BannerNotification
        type="default"
        title={title}
        description={subTitle ?? undefined}
        illustration={ATTENTION}
      />
    </View>
  );
});

export const TechInfoShelf = ({shelf, markAsVisible}: ShelfProps<ShelfOf<'tech_info'>>) => {
  // Runs after the first render, and again only if the callback itself changes.
  useEffect(markAsVisible, [markAsVisible]);
  return <TechInfoBlock title={shelf.title} subTitle={shelf.data.subTitle} />;
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  block: {
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: SHELF_CONTAINER_BORDER_RADIUS,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
