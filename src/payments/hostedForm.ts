const escaped = (text: string) =>
  text.replace(/[&<>"'\r\n]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A page that posts the set-up to the provider, whose card form then replaces it. */
export const hostedFormPage = (url: string, xml: string) => `<!doctype html>
<meta charset="utf-8">
<form name="apcopay" id="apcopay" method="post" action="${escaped(url)}">
<input type="hidden" name="params" value="${escaped(xml)}">
<input type="submit" value="Add Credit Card" hidden>
</form>
<script>document.forms.apcopay.submit()</script>`;
