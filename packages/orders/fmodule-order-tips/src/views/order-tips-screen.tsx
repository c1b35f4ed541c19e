/*
 * Shows the thanks and the people who worked on an order, from the state of one module instance.
 * The body is the list once partners exist, a notice with a retry after a failure, or a skeleton
 * while the request runs. Presses go out as messages, and the module's `update` decides what
 * follows. The instance is disposed of together with the route.
 */
import {getSupervisor} from '@lmco/core-runtime';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {ORDER_TIPS_TRANSFER_STACK_NAME} from '@lmco/fmodule-order-tips-transfer';
import {preloadScreens} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {makeHumaneTorvenTipsTitle} from '../title';
import {Partner, PHOTO_SIZE} from './partner';
import {TipsComponent} from './tips-component';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch' | 'instanceID'>;

/**
 * Two columns stand in for the people. The circle has a radius of 96 / 2 = 48, the same as the
 * photo in `Partner`.
 */
const PartnersSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.people}>
        {[0, 1].map(index => (
          <View key={index} style={styles.shapes}>
            <Circle radius={PHOTO_SIZE / 2} />
            <Rectangle width={96} height={20} radius={6} />
            <Rectangle width={128} height={32} radius={6} />
            <Rectangle width={136} height={40} radius={20} />
          </View>
        ))}
      </View>
    </Skeleton>
  );
};

/** Thanks the customer, and shows the people whom they can tip. */
export const HumanTorvenScreen = ({state, dispatch, instanceID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {shippingPartners, hasFailed, userName, source} = state;
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => {
    // The disposal is handed to the route and isn't returned as the cleanup of this effect, so a
    // re-run of the effect doesn't end the instance by itself.
    endWithRoute(() => getSupervisor().dispose(instanceID));
  }, [endWithRoute, instanceID]);
  // Preloaded, so that a press opens the screen at once.
  useEffect(() => preloadScreens([ORDER_TIPS_TRANSFER_STACK_NAME]), []);
  // `Partner` is memoized, so this function has to stay the same between renders; a new one each
  // time would redraw every person.
  const thank = useCallback((uuid: string) => dispatch(msgs.orderTipsForPartnerPressed({uuid})), [dispatch]);
  // An undefined list counts as having people, so the subtitle also stands above the skeleton and
  // the error notice. Only a loaded, empty list removes it.
  const hasPeople = shippingPartners === undefined || shippingPartners.length > 0;
  return (
    <TipsComponent
      title={makeHumaneTorvenTipsTitle(userName, source)}
      {...(hasPeople && {subtitle: t('workedOnOrder')})}
      onClose={() => dispatch(msgs.backPressed())}
      testID="OrderTips"
    >
      {shippingPartners ? (
        <View style={styles.people}>
          {shippingPartners.map(partner => (
            <Partner key={partner.uuid} partner={partner} onPress={thank} />
          ))}
        </View>
      ) : hasFailed ? (
        <View style={styles.notice}>
          <BlockNotice onPress={() => dispatch(msgs.retryPressed())} />
        </View>
      ) : (
        <PartnersSkeleton />
      )}
    </TipsComponent>
  );
};

export const OrderTipsScreen = connectToRoute(moduleDefinition, HumanTorvenScreen);

/**
 * `shapes` repeats the width limits of `person` in `Partner`; change both together, or the columns
 * shift when the people arrive.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  people: {...components.row, justifyContent: 'center', gap: paddings.x6, marginTop: paddings.x16},
  notice: {marginTop: paddings.x16},
  shapes: {flex: 1, maxWidth: 200, alignItems: 'center', gap: paddings.x4},
}));
