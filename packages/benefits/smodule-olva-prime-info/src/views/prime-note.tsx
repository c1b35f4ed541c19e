import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';

type Props = {
  /** Double asterisks enclose the important words: "За **этот заказ** вернём". */
  readonly text: string;
  readonly isBold?: boolean;
  readonly testID?: string | undefined;
};

/** A line of text on a banner of the subscription. */
export const PrimeNote = ({text, isBold = false, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const Style = isBold ? Typography.BodyMBold : Typography.BodyM;
  return (
    <Style style={styles.note} testID={testID}>
      {text.split(/(\*\*.+?\*\*)/).map((part, index) =>
        /^\*\*.+\*\*$/.test(part) ? (
          <Style key={index} style={styles.note}>
            {part.slice(2, -2)}
          </Style>
        ) : (
          part
        ),
      )}
    </Style>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({note: {color: colors.text.onLightTextSecondary}}));
