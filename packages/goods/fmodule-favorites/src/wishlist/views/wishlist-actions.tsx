import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../../messages';
import {makeMsgForTab, tabMsgs} from '../../messages';
import {t} from '../texts';

type PillProps = {readonly text: string; readonly onPress: () => void; readonly testID: string};

const Pill = ({text, onPress, testID}: PillProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea drawnHeight={40} onPress={onPress} style={styles.pill} testID={testID}>
      <Typography.BodyMBold numberOfLines={1}>{text}</Typography.BodyMBold>
    </PressArea>
  );
};

type Props = {readonly isShareable: boolean; readonly dispatch: (message: Msg) => void};

/** Actions for the owner of the wishlist: share it and add products. */
export const WishlistActions = ({isShareable, dispatch}: Props) => (
  <>
    {isShareable ? (
      <Pill
        text={t('sharedWhishlistModal.actions.sharedButtonText')}
        onPress={() => dispatch(makeMsgForTab('wishlist', tabMsgs.SHARE()))}
        testID="WishlistShare"
      />
    ) : null}
    <Pill
      text={t('sharedWhishlistModal.actions.addProductButtonText')}
      onPress={() => dispatch(makeMsgForTab('wishlist', tabMsgs.ADD_ITEM()))}
      testID="WishlistAdd"
    />
  </>
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  pill: {
    justifyContent: 'center',
    height: 40,
    borderRadius: 20,
    paddingHorizontal: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
