import type {BoundProps} from '@lmco/core-runtime/views';
import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonRound, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {type ReactNode, useEffect} from 'react';
import {View} from 'react-native';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {isLoadedState} from '../state';
import {t} from '../texts';

const Row = ({state: {retailer, info, isProcessing}, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const name = retailer?.loyaltyName ?? '';
  const hasCard = retailer?.status === 'registered';
  useEffect(() => dispatch(msgs.TOGGLE_VIEWED()), [dispatch]);
  return (
    <View style={styles.row} testID="AddRetailerCardBlock">
      <ZivavoVavImage source={{uri: info?.image}} style={styles.picture} />
      <View style={styles.texts}>
        <Typography.BodyMBold>{t(hasCard ? 'block.active' : 'block.offer', {name})}</Typography.BodyMBold>
        <Typography.BodyS style={styles.about}>{t(hasCard ? 'block.works' : 'block.about')}</Typography.BodyS>
      </View>
      {hasCard ? (
        <ButtonRound
          icon={IconNames.lineCross16}
          size="s"
          style="secondary"
          accessibilityLabel={t('accessibility.remove', {name})}
          isDisabled={isProcessing}
          onPress={() => dispatch(msgs.DELETE_CARD())}
        />
      ) : (
        <ButtonDefault
          size="s"
          buttonStyle="secondary"
          title={t('block.add')}
          onPress={() => dispatch(msgs.OPEN_ADD_CARD_MODAL())}
        />
      )}
    </View>
  );
};

/**
 * Shows the retailer's card, or offers it if it hasn't been offered elsewhere. Renders nothing for retailers
 * without a card.
 */
export const AddRetailerCardBlock = ({children, ...flags}: Flags & {readonly children?: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, flags);
  const hasCard = state.retailer?.status === 'registered';
  return isLoadedState(state) && (hasCard || !state.wasOfferedElsewhere) ? (
    <PageBlock style={styles.island}>
      <Row state={state} dispatch={dispatch} />
      {children}
    </PageBlock>
  ) : null;
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  island: {gap: paddings.x4},
  row: {...components.rowAI, gap: paddings.x6, minHeight: 48},
  picture: {width: 40, height: 40},
  texts: {flex: 1},
  about: {color: colors.text.textTertiary},
}));
