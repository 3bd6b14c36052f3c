import { lerEquipasDoAdjunto } from '@/athletes';
import type { PapeisDePessoal } from '@/data/api';
import { copiarTexto } from '@/platform/areaDeTransferencia';
import { useCarregarLocal } from '@/shell/carregar';
import { translate, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, Cartao, NavCard, SecondaryButton, Text } from '@/ui';
import { useCodigoPessoal } from '../useCodigoPessoal';
import { usePapeisDePessoal } from './usePapeisDePessoal';

/** The ways into what somebody does for a club or as an assistant; a director's own clubs only with `dirigente`. */
export function PessoalEntradas({ dirigente = false }: { dirigente?: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados, estado } = usePapeisDePessoal(dirigente);
  if (!dados) return estado === 'erro' && <AdjuntoSemRede />;

  const { a_espera, visao, administrativo, adjunto } = dados;
  return (
    <>
      {a_espera && <AEspera espera={a_espera} />}
      {visao.map(({ entidade_id, nome: clube }) => (
        <NavCard
          key={`visao ${entidade_id}`}
          wide
          icon="grid"
          title={t('pessoal.visao', { clube })}
          subtitle={t('pessoal.visaoSub')}
          onPress={() => abrir('visao-clube', { entidadeId: String(entidade_id) })}
        />
      ))}
      {administrativo.map(({ entidade_id, nome: clube }) => (
        <NavCard
          key={`equipas ${entidade_id}`}
          wide
          icon="shield-check"
          title={t('pessoal.homeAdministrativo', { clube })}
          subtitle={t('pessoal.homeAdministrativoSub')}
          onPress={() => abrir('clube-equipas', { entidadeId: String(entidade_id) })}
        />
      ))}
      {administrativo.map(({ entidade_id, nome }) => (
        <NavCard
          key={`secretaria ${entidade_id}`}
          wide
          icon="clipboard-list"
          title={t('secretaria.entrada')}
          subtitle={nome || t('secretaria.entradaSub')}
          onPress={() => abrir('secretaria', { entidadeId: String(entidade_id), nome })}
        />
      ))}
      {adjunto.map(({ team_id, equipa }) => (
        <Adjunto key={`equipa ${team_id}`} id={team_id} name={equipa} />
      ))}
    </>
  );
}

function Adjunto({ id, name }: { id: number; name: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <NavCard
      wide
      icon="whistle"
      title={t('pessoal.homeAdjunto', { equipa: name })}
      subtitle={t('pessoal.homeAdjuntoSub')}
      onPress={() => abrir('equipa', { id: String(id), name })}
    />
  );
}

/** After a restart on the touchline this is an assistant's way back to the match that he was recording. */
function AdjuntoSemRede() {
  const { dados = [] } = useCarregarLocal(['equipas-do-adjunto'], () => lerEquipasDoAdjunto(), { esquecer: true });
  return dados.map(({ id, name }) => <Adjunto key={id} id={id} name={name} />);
}

/** For somebody who waits to be appointed: whoever appoints them types this code. */
function AEspera({ espera }: { espera: NonNullable<PapeisDePessoal['a_espera']> }) {
  const { t, lang } = useI18n();
  const codigo = useCodigoPessoal();
  const { quem_nomeia } = espera;
  const pelo_quem = espera.pelo_quem ?? `por ${quem_nomeia}`;
  const papel = translate(lang, `dados.perfil_${espera.papel}`).toLowerCase();
  // The service says in Portuguese who appoints the person; in English that follows from the role.
  const nomeia = espera.papel === 'adjunto' ? 'Treinador' : 'Clube';
  const pelo = t(`pessoal.pelo${nomeia}`, { dito: pelo_quem });
  const quem = t(`pessoal.quem${nomeia}`, { dito: quem_nomeia });
  // A refused copy is no news: the code stands in the text.
  const copiar = (texto: string) =>
    copiarTexto(texto).then(
      () => appAlert(t('pessoal.codigoCopiado')),
      () => {},
    );
  return (
    <Cartao cor="aviso" tinta title={t('pessoal.aEsperaTitulo', { pelo })}>
      <Text letra="nota">{t('pessoal.aEsperaTxt', { papel, codigo: codigo ?? '…', quem })}</Text>
      {!!codigo && <SecondaryButton icon="copy" label={t('pessoal.copiarCodigo')} onPress={() => copiar(codigo)} />}
    </Cartao>
  );
}
