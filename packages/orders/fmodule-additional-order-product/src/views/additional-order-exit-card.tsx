import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';

type Props = {readonly title: string; readonly titleButton: string; readonly onPress: () => void};

/** Says that products go into the order, and has a button to leave. */
export const AdditionalOrderExitCard = ({title, titleButton, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <BottomBar testID="AdditionalOrderExitCard">
      <Typography.BodyMBold numberOfLines={1} style={styles.title}>
        {title}
      </Typography.BodyMBold>
      <ButtonDefault
        size="m"
        buttonStyle="secondary"
        title={titleButton}
        onPress={onPress}
        prefixTestID="AdditionalOrderExit"
      />
    </BottomBar>
  );
};

const stylesheet = createStyleSheet(() => ({title: {flex: 1}}));
