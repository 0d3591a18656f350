import { helpHosts } from '#connection/hosts/deployment_constants.ts';

const articles = `https://${helpHosts.knowledgeBase}/hc/en-us/articles`;
const remoteTachograph = `${articles}/360043120104-Remote-Tachograph-Installation`;

export const installerHelpLinks = {
  gatewayInstallation: `${articles}/360043120101-Install-the-Vehicle-Gateway`,
  gatewayTroubleshooting: `${articles}/360043120102-Vehicle-Gateway-Troubleshooting`,
  gatewayProduct: `https://${helpHosts.products}/products/vehicle-gateway`,
  cableGuide: `${articles}/360043120103-Which-Cable-Connects-the-Gateway`,
  rp1226Cable: `${articles}/360043120105-Cable-Install-Guide#rp1226`,
  remoteTachograph,
  fmsPort: `${remoteTachograph}#fms-port`,
} as const;
