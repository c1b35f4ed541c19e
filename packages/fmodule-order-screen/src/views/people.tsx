import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ImageWithFallback, Typography} from '@lmco/dsgn-sstm/views';
import {EShipmentState} from '@lmco/smodule-current-order';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {Performer} from '../server';
import {ShippingTeamMemberRoles} from '../server';
import {t} from '../texts';

type Props = {readonly performer: Performer; readonly state: string | null | undefined};

const describeRole = ({role}: Performer, state: Props['state']): string => {
  if (role === ShippingTeamMemberRoles.DRIVER)
    return t(state === EShipmentState.SHIPPING ? 'people.brings' : 'people.courier');
  return t(state === EShipmentState.COLLECTING ? 'people.collects' : 'people.shopper');
};

const Person = memo(({performer, state}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {avatarUrl, name, role} = performer;
  const source = useMemo(() => (avatarUrl ? {uri: avatarUrl} : undefined), [avatarUrl]);
  return (
    <View style={styles.person} accessible>
      <View style={styles.face}>
        {source ? (
          <ImageWithFallback source={source} resizeMode="cover" style={styles.photo} />
        ) : (
          <Icon name={role === ShippingTeamMemberRoles.DRIVER ? 'deliveryCourier24' : 'deliverySoftBag24'} />
        )}
      </View>
      <View style={styles.texts}>
        <Typography.BodyMBold numberOfLines={1}>{name}</Typography.BodyMBold>
        <Typography.BodyS style={styles.role}>{describeRole(performer, state)}</Typography.BodyS>
      </View>
    </View>
  );
});

/** Who is busy with the order. */
export const People = memo(
  ({performers, state}: {readonly performers: readonly Performer[]; readonly state: Props['state']}) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.row} testID="OrderPeople">
        {performers.map(performer => (
          <Person key={performer.uuid} performer={performer} state={state} />
        ))}
      </View>
    );
  },
);

const FACE = 40;

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {...components.row, flexWrap: 'wrap', gap: paddings.x6},
  person: {...components.rowAI, gap: 10, flexGrow: 1, flexBasis: 140},
  face: {
    ...components.hidden,
    width: FACE,
    height: FACE,
    borderRadius: FACE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  photo: {width: FACE, height: FACE},
  texts: {flexShrink: 1},
  role: {color: colors.text.textTertiary},
}));
