import {useSignal} from '@lmco/core-runtime/views';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {DaasPath} from '../daas-path';

type Props = ButtonDefaultProps & {
  readonly path: Pick<DaasPath, 'state'>;
  /** If false, the button ignores the state of the route. */
  readonly enableStateValidation?: boolean;
  readonly invalidButtonStyle?: ButtonDefaultProps['buttonStyle'];
};

/** The button for the next step. If the route is unavailable, it shows the reason and can't be pressed. */
export const SubmitPathButton = ({
  path,
  enableStateValidation = true,
  buttonStyle,
  invalidButtonStyle = buttonStyle,
  title,
  isDisabled = false,
  isLoading = false,
  ...props
}: Props) => {
  const {state} = useSignal(path.state);
  if (!enableStateValidation)
    return <ButtonDefault {...props} {...{title, buttonStyle, isDisabled, isLoading}} size="xl" />;
  const {status} = state;
  const text = status === 'invalid' ? state.errorShort : typeof title === 'string' ? title : title?.text;
  return (
    <ButtonDefault
      {...props}
      size="xl"
      title={text === undefined ? undefined : {text, style: 'semibold'}}
      buttonStyle={status === 'invalid' ? invalidButtonStyle : buttonStyle}
      isDisabled={isDisabled || status !== 'valid'}
      isLoading={isLoading || status === 'loading' || status === 'refreshing'}
    />
  );
};
