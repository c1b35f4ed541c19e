/** Returns the link with which the bank's app, or its web page, sends a customer to our app. */
export const getBankLink = async (
  address: string,
  path: '/olva_id' | '/olva_id/app',
  who: string,
  fields: Record<string, string>,
) => {
  const clients = await (await fetch(`${address}/olva_id/app`)).text();
  const [, sub = ''] = new RegExp(`name="sub" value="([^"]+)"[^>]*>\\s*<span>${who}`).exec(clients) ?? [];
  const response = await fetch(address + path, {
    method: 'POST',
    redirect: 'manual',
    headers: {'content-type': 'application/x-www-form-urlencoded'},
    body: new URLSearchParams({sub, ...fields}).toString(),
  });
  return new URL(response.headers.get('location') ?? '', address);
};

/** The fields that a press on "Открыть Торвен" in the bank's app sends. */
export const OPEN_APP_FIELDS = {to: 'profile', phone: '', action: 'open'};
