import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';

type Props = {readonly title: string; readonly onOpenWishlist: () => void};

/** Leads to the wishlist, which has a page of its own. */
export const WishlistBanner = ({title, onOpenWishlist}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textPrimary} = theme.colors.text;
  return (
    <PressArea role="button" onPress={onOpenWishlist} style={styles.banner} testID="WishlistBanner">
      <Icon name={IconNames.offerGift24} color={textPrimary} />
      <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={textPrimary} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x4,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {flex: 1},
}));
