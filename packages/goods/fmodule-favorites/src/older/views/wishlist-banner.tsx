import {IconNames} from '@lmco/dsgn-sstm';
import {ArrowBanner} from '@lmco/dsgn-sstm/views';

type Props = {readonly title: string; readonly onOpenWishlist: () => void};

/** Opens the wishlist, which has its own screen. */
export const WishlistBanner = ({title, onOpenWishlist}: Props) => (
  <ArrowBanner
    title={title}
    icon={IconNames.offerGift24}
    onPress={onOpenWishlist}
    style={place}
    testID="WishlistBanner"
  />
);

const place = {marginBottom: 8};
