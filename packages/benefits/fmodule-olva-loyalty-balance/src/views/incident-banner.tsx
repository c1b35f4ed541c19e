import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import type {Loyalty} from '@lmco/smodule-loyalties';
import {selectInformingByIdFromLoyaltyState} from '@lmco/smodule-loyalties';
import {View} from 'react-native';

type Props = {readonly loyaltyState: Loyalty | null};

/** The programme's message about its own incident. */
export const LoyaltyIncidentBanner = ({loyaltyState}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const notice = selectInformingByIdFromLoyaltyState(loyaltyState, 'balanceModal');
  return notice ? (
    <View style={styles.place}>
      <BannerNotification
        type="error"
        icon={{name: IconNames.notificationInfo24, color: theme.colors.text.textNegative}}
        title={notice.title}
        description={notice.subtitle}
        prefixTestID="LoyaltyIncident"
      />
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({
  place: {alignSelf: 'stretch', marginBottom: paddings.x4},
}));
