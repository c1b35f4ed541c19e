import {useSignal} from '@lmco/core-runtime/views';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {DaasPath} from '../daas-path';

type Props = ButtonDefaultProps & {
  readonly path: Pick<DaasPath, 'state'>;
  /** Without it the route decides nothing. */
  readonly enableStateValidation?: boolean;
  readonly invalidButtonStyle?: ButtonDefaultProps['buttonStyle'];
};

/** The next step, which a route that can't be served says no to by itself. */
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
