import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {memo} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {View} from 'react-native';

type InstallmentHeaderProps = PropsWithChildren<{
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly hasBigInstallmentIcon: boolean;
  readonly titleStyles?: StyleProp<TextStyle>;
}>;

export const InstallmentHeader = memo((props: InstallmentHeaderProps) => {
  const {title, subtitle, hasBigInstallmentIcon, titleStyles, children} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Icon
        name={hasBigInstallmentIcon ? IconNames.paymentPaymentInParts32 : IconNames.paymentPaymentInParts24}
        size={hasBigInstallmentIcon ? 32 : 24}
      />
      <View style={styles.texts}>
        <Typography.BodyLBold role="heading" aria-label={title} numberOfLines={1} style={titleStyles}>
          {title}
        </Typography.BodyLBold>
        {subtitle ? (
          <Typography.BodyM aria-label={subtitle} numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyM>
        ) : null}
      </View>
      {children}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  texts: {flex: 1, maxHeight: 44},
  subtitle: {marginTop: -2, color: colors.text.textSecondary},
}));
