import AxeBuilder from '/work/main/node_modules/@axe-core/playwright';
import {launchBrowser} from '/work/main/e2e/browser';
import {takePhone} from '/work/main/e2e/phone';
(async () => {
  const browser = await launchBrowser({});
  for (const family of process.argv.slice(2)) {
    const context = await takePhone(browser, {viewport: {width: 390, height: 3000}});
    const page = await context.newPage();
    await page.goto(`http://localhost:8090/?family=${family}`, {waitUntil: 'networkidle'});
    await page.waitForTimeout(800);
    const Builder = (AxeBuilder as any).default ?? AxeBuilder;
    const {violations} = await new Builder({page}).analyze();
    for (const v of violations) console.log(family, v.impact, v.id, v.nodes.length, v.nodes.slice(0, 6).map((n: any) => n.html.slice(0, 260) + '\n    ' + n.failureSummary.replace(/\n/g, ' ').slice(0, 300)).join('\n  '));
    console.log(family, 'done', violations.length);
    await context.close();
  }
  await browser.close();
})();
