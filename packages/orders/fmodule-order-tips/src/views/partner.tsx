/*
 * Draws the column of one person: a round photo or an icon, the name, what they did and a button.
 * The role selects the icon, the activity text, the accessibility label and the test ID.
 * `tipsEnabled` isn't read here, so the button looks the same for people who can't be tipped, and
 * the refusal comes only after the press.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, ImageWithFallback, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {describeActivity} from '../activity';
import type {ShippingPartner} from '../server';
import {ShippingTeamMemberRoles} from '../server';
import {t} from '../texts';

type Props = {
  readonly partner: ShippingPartner;
  /**
   * Receives the ID as an argument, so that the parent can give one stable function to all people.
   */
  readonly onPress: (uuid: string) => void;
};

/** A person who has worked on the order, with a button to tip them. */
export const Partner = memo(({partner, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {uuid, name, role, avatarUrl} = partner;
  // Without a source from this hook, the circle shows the icon of the role instead.
  const source = usePicture(avatarUrl, PHOTO_SIZE);
  const isDriver = role === ShippingTeamMemberRoles.DRIVER;
  return (
    <View style={styles.person}>
      <View style={styles.face}>
        {source ? (
          <ImageWithFallback source={source} resizeMode="cover" style={styles.photo} />
        ) : (
          <Icon name={isDriver ? 'deliveryCourier24' : 'deliverySoftBag24'} />
        )}
      </View>
      {name ? <Typography.H5Bold numberOfLines={1}>{name}</Typography.H5Bold> : null}
      <Typography.BodyS style={styles.activity}>{describeActivity(partner)}</Typography.BodyS>
      <ButtonDefault
        size="m"
        buttonStyle="secondary"
        title={t('leaveTips')}
        accessibilityLabel={t(isDriver ? 'tipsCourier' : 'tipsPicker')}
        onPress={() => onPress(uuid)}
        prefixTestID={`tips_${role}`}
      />
    </View>
  );
});

/**
 * The skeleton of the screen uses this size as well, so that both circles match.
 */
export const PHOTO_SIZE = 96;

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  person: {flex: 1, maxWidth: 200, alignItems: 'center', gap: paddings.x2},
  face: {
    ...components.hidden,
    width: PHOTO_SIZE,
    height: PHOTO_SIZE,
    borderRadius: PHOTO_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: paddings.x4,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  photo: {width: PHOTO_SIZE, height: PHOTO_SIZE},
  // Keeps both buttons in one line, however long the texts above them are.
  activity: {flexGrow: 1, marginBottom: paddings.x6, textAlign: 'center', color: colors.text.textTertiary},
}));
