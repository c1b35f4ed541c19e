import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import type {UserProfit} from '@lmco/smodule-user-profit';

type Props = {readonly userProfit: UserProfit | undefined};

/** What the customer has gained with the service. */
export const ProfitBlock = ({userProfit}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!userProfit) return null;
  const {profit, profitAchievements} = userProfit;
  return (
    <PageBlock testID="UserProfit">
      <Typography.BodyMBold>
        {profit?.profitTotalText ?? profitAchievements.profitPlaceholder}
      </Typography.BodyMBold>
      {profit ? <Typography.BodyS>{profit.firstShippingText}</Typography.BodyS> : null}
      <Typography.BodyS style={styles.about}>{profitAchievements.profitDescription}</Typography.BodyS>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({about: {color: colors.text.textTertiary}}));
