import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PageBlock, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {UserProfit} from '@lmco/smodule-user-profit';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';

type Props = {readonly userProfit: UserProfit | undefined; readonly dispatch: (msg: Msg) => void};

/** What the customer has saved with the app, and a button to save more. */
export const ProfitBlock = ({userProfit, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  if (!userProfit) return null;
  const {profit, profitAchievements} = userProfit;
  const {title, subtitle} = profitAchievements.button;
  return (
    <PageBlock testID="UserProfit">
      <Typography.BodyMBold>
        {profit?.profitTotalText ?? profitAchievements.profitPlaceholder}
      </Typography.BodyMBold>
      {profit ? <Typography.BodyS>{profit.firstShippingText}</Typography.BodyS> : null}
      <Typography.BodyS style={styles.about}>{profitAchievements.profitDescription}</Typography.BodyS>
      <PressArea
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
        onPress={() => dispatch(msgs.tapSaveMore())}
        testID="UserProfitButton"
      >
        <View style={styles.texts}>
          <Typography.BodyMBold>{title}</Typography.BodyMBold>
          {subtitle ? <Typography.BodyS style={styles.about}>{subtitle}</Typography.BodyS> : null}
        </View>
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
      </PressArea>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  about: {color: colors.text.textTertiary},
  button: {
    ...components.rowAI,
    gap: paddings.x4,
    minHeight: 48,
    marginTop: paddings.x6,
    paddingHorizontal: paddings.x6,
    paddingVertical: paddings.x4,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1},
}));
