/*
 * Answers both requests for network settings with one cancelable alert, differing only in its
 * title, that points to the computer's own settings; no network state is read or changed.
 */
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';

/** Leads to the places where the phone is put on a network. */
export interface OpenEthCfg {
  showEthernetSettings(): void;
  showWifiSettings(): void;
}

export const openEthCfg = makeService<OpenEthCfg>(() => {
  // `current` is read at each call, not once when this service is made.
  const show = (network: string) =>
    alertDialogs.current.show({
      title: `${network} settings`,
      message: "This phone uses your computer's network. You can change it in the computer's own settings.",
      isCancelable: true,
    });
  return { showEthernetSettings: () => show('Ethernet'), showWifiSettings: () => show('Wi-Fi') };
});
