import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useMemo, useRef} from 'react';
import {tBlock} from '../texts';

type AllToolsDisabledProps = {readonly onShown?: (text: string) => void};

/** Says that a press on a tool explains why it can't be chosen. */
export const AllToolsDisabledNotification = memo<AllToolsDisabledProps>(({onShown}) => {
  const title = tBlock('allToolsDisabledTitle');
  const description = tBlock('allToolsDisabledDescription');
  const latestOnShown = useRef(onShown);
  useEffect(() => latestOnShown.current?.(`${title}\n${description}`), [title, description]);
  return <BannerNotification type="error" title={title} description={description} />;
});
AllToolsDisabledNotification.displayName = 'AllToolsDisabledNotification';

type TechnicalErrorProps = {
  readonly isServerError: boolean;
  readonly isEmptyTools: boolean;
  readonly onSupportPress: () => void;
  readonly onUpdatePress: () => void;
  readonly onShown?: (reason: string, text: string) => void;
};

const SERVER_ERROR = 'server_error_or_timeout';
const NO_TOOLS = 'the_retailer_does_not_have_payment_methods';

/** Shown instead of the payment tools if there are none, or if they failed to load. */
export const TechnicalErrorBlock = ({
  isServerError,
  isEmptyTools,
  onSupportPress,
  onUpdatePress,
  onShown,
}: TechnicalErrorProps) => {
  const update = useMemo(() => ({text: tBlock('updateButton'), onPress: onUpdatePress}), [onUpdatePress]);
  const support = useMemo(
    () => ({text: tBlock('callToSupportButton'), onPress: onSupportPress}),
    [onSupportPress],
  );
  const title = tBlock('technicalIssuesTitle');
  const description = tBlock(isServerError ? 'serverErrorDescription' : 'noPaymentToolsDescription');
  const action = isServerError ? update : support;

  const latestOnShown = useRef(onShown);
  latestOnShown.current = onShown;
  const text = `${title}\n${description}\n${action.text}`;
  useEffect(() => {
    if (isServerError || isEmptyTools) latestOnShown.current?.(isServerError ? SERVER_ERROR : NO_TOOLS, text);
  }, [isServerError, isEmptyTools, text]);

  return isServerError || isEmptyTools ? (
    <BannerNotification type="error" title={title} description={description} action={action} />
  ) : null;
};

type GatewayProps = {
  readonly isWarningShown: boolean;
  readonly isRecoveredShown: boolean;
  readonly onUpdatePress: () => void;
  readonly onWarningClose: () => void;
  readonly onRecoveredClose: () => void;
  readonly onShown?: (text: string) => void;
};

/** Says that saved cards don't work, or that they work again. */
export const GatewayNotifications = memo<GatewayProps>(
  ({isWarningShown, isRecoveredShown, onUpdatePress, onWarningClose, onRecoveredClose, onShown}) => {
    const title = tBlock('gatewayBrokenTitle');
    const description = tBlock('gatewayBrokenDescription');
    const fixed = tBlock('gatewayFixedDescription');
    const action = useMemo(() => ({text: tBlock('updateButton'), onPress: onUpdatePress}), [onUpdatePress]);
    const text = isWarningShown ? `${title}\n${description}` : isRecoveredShown ? fixed : undefined;
    const latestOnShown = useRef(onShown);
    latestOnShown.current = onShown;
    useEffect(() => {
      if (text) latestOnShown.current?.(text);
    }, [text]);

    const closeLabel = tBlock('closeAccessibilityLabel');
    if (isWarningShown) {
      return (
        <BannerNotification
          type="attention"
          title={title}
          description={description}
          action={action}
          onRequestClose={onWarningClose}
          closeLabel={closeLabel}
        />
      );
    }
    return isRecoveredShown ? (
      <BannerNotification description={fixed} onRequestClose={onRecoveredClose} closeLabel={closeLabel} />
    ) : null;
  },
);
