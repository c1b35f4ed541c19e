import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, LineControlButtonIcon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useModule as usePickupPoints} from '@lmco/smodule-pickup-points/views';
import type {Store} from '@lmco/smodule-stores';
import {getFormattedDistance, withDistance} from '@lmco/utils-formatters';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

const semibold = (text: string) => ({text, style: 'semibold'}) as const;

const CHEVRON = {name: IconNames.chevronsChevronDown24} as const;

type AddressProps = {
  readonly store: Store | null | undefined;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

const getAddress = (store: AddressProps['store']): string => store?.location?.fullAddress ?? '';

export const PickupAddressInfo = ({store, dispatch}: AddressProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <PickupAddressWithMapButton
        fullAddress={getAddress(store)}
        onAddressPress={() => dispatch(msgs.changeAddressPress())}
        onOpenMapPress={() => dispatch(msgs.openPickupMap())}
      />
    </View>
  );
};

type AddressWithMapButtonProps = {
  readonly fullAddress: string;
  readonly onAddressPress: () => void;
  readonly onOpenMapPress: () => void;
};

/** Pickup address of a pharmacy, with a button that shows it on the map. */
export const PickupAddressWithMapButton = ({
  fullAddress,
  onAddressPress,
  onOpenMapPress,
}: AddressWithMapButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column}>
      <LineControlButtonIcon
        size="s"
        componentStyle="default"
        title={fullAddress}
        actionIcon={CHEVRON}
        actionSize="l"
        actionStyle="primary"
        accessibilityLabel={t('pickupAddressLabel', {text: fullAddress})}
        onPress={onAddressPress}
      />
      <View aria-hidden>
        <ButtonDefault
          size="s"
          buttonStyle="secondary"
          title={semibold(t('pickupAddressOnMap'))}
          onPress={onOpenMapPress}
        />
      </View>
    </View>
  );
};

type LineProps = {
  readonly address: string;
  readonly distance?: string | undefined;
  readonly isPickupPoint: boolean;
  readonly isClosest: boolean;
  readonly testID?: string | undefined;
  readonly onPress: () => void;
};

/** Pickup address and distance, in two short lines. */
export const PickupAddressLine = (props: LineProps) => {
  const {address, distance, isPickupPoint, isClosest, testID, onPress} = props;
  const {styles, theme} = useStyles(stylesheet);
  // Pickup points are only searched near the customer, so all of them are close.
  const distanceTitle = isPickupPoint
    ? t('distanceStorePickupPoint')
    : isClosest
      ? t('distanceStore')
      : undefined;
  const quiet = withDistance(distanceTitle, distance);
  return (
    <PressArea
      drawnHeight={48}
      testID={testID}
      onPress={onPress}
      aria-label={t('pickupAddressLabel', {text: address})}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
    >
      <Icon name={IconNames.deliveryPin24} />
      <View style={styles.texts}>
        <Typography.BodyMBold numberOfLines={2}>{address}</Typography.BodyMBold>
        {quiet ? <Typography.BodyS style={styles.quiet}>{quiet}</Typography.BodyS> : null}
      </View>
      <Icon name={IconNames.chevronsChevronDown16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

export const AddressInfoWrapper = ({store, dispatch, testID}: AddressProps) => {
  const [, points] = usePickupPoints();
  return (
    <PickupAddressLine
      testID={testID}
      address={getAddress(store)}
      distance={store?.distance ? getFormattedDistance(store.distance) : undefined}
      isPickupPoint={points.selectPickupPointById(store?.serverId) !== undefined}
      isClosest={store?.vertical === 'grocery' && (store.closest ?? false)}
      onPress={() => dispatch(msgs.changeAddressPress())}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  column: {gap: paddings.x4, alignItems: 'flex-start'},
  block: {marginHorizontal: paddings.x2, marginBottom: paddings.x4},
  line: {...components.rowAI, gap: paddings.x6, minHeight: 48, paddingHorizontal: paddings.x2},
  pressed: {opacity: 0.7},
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
}));
