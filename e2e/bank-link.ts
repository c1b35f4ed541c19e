/** Sends the form of a bank's page. Returns the link that leads back to our app. */
export const sendBankForm = async (page: URL | string, fields: Record<string, string>): Promise<string> => {
  const {origin, pathname, searchParams} = new URL(page);
  const response = await fetch(origin + pathname, {
    method: 'POST',
    redirect: 'manual',
    headers: {'content-type': 'application/x-www-form-urlencoded'},
    body: new URLSearchParams({...Object.fromEntries(searchParams), ...fields}).toString(),
  });
  return response.headers.get('location') ?? '';
};

/** Returns the link with which the bank's app, or its web page, sends a customer to our app. */
export const getBankLink = async (
  address: string,
  path: '/olva_id' | '/olva_id/app',
  who: string,
  fields: Record<string, string>,
) => {
  const clients = await (await fetch(`${address}/olva_id/app`)).text();
  const [, sub = ''] = new RegExp(`name="sub" value="([^"]+)"[^>]*>\\s*<span>${who}`).exec(clients) ?? [];
  return new URL(await sendBankForm(address + path, {sub, ...fields}), address);
};

/** The fields that a press on "Открыть Торвен" in the bank's app sends. */
export const OPEN_APP_FIELDS = {to: 'profile', phone: '', action: 'open'};
